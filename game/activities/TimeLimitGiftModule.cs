namespace Hotfix.Game.Modules;

/// <summary>Offers no gifts yet.</summary>
public sealed class TimeLimitGiftModule : ModuleBase
{
    public Task OpenPowerGift() => Task.CompletedTask;
}
