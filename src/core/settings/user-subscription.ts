/** Whether a member takes a subscription. */
export interface UserSubscription {
  subscriptionId: number;
  value: boolean;
  translationKey: string | number;
}
