namespace Hotfix.Game.Modules;

/// <summary>No daily gifts yet.</summary>
public sealed class DailyGiftModule : ModuleBase
{
    public bool DailyGiftAvailable() => false;

    public bool DailyGiftNeedShow() => false;

    public long GetDisappearTime() => 0;
}
