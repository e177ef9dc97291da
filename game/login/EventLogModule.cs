namespace Hotfix.Game.Modules;

/// <summary>Reports nothing yet.</summary>
public sealed class EventLogModule : ModuleBase
{
    public void SubmitUserInfo(bool isFirstReg) { }
    public void LogProgressLevel(int level) { }

    // So many videos in all.
    public void LogAdView10() { }
    public void LogAdView20() { }
    public void LogAdView30() { }
}
