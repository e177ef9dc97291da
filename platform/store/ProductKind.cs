namespace Platform;

public enum ProductKind
{
    Consumable,
    NonConsumable,
    Subscription,
}
