namespace Hotfix.Game.Modules;

/// <summary>Until activities exist there is no fund to mark; the activity module's own method then hides this one.</summary>
public static class MissingGrowFund
{
    public static void PurchaseGrowFund(this ActivityModule module, int actId, int payCost) =>
        throw new KeyNotFoundException($"No activity {actId}");
}
