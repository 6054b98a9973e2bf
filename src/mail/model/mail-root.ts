/** How the addresses of a group's mail begin. 0 stands for the platform. */
export const mailRoot = (groupId: number): string => (groupId ? `/groups/${groupId}` : '');
