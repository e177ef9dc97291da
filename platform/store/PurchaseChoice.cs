namespace Platform;

public enum PurchaseChoice
{
    Confirm,
    Cancel,
    Fail,
}
