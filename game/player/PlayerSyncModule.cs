/*
 * Accepts calls to pause and resume uploads, and does nothing on either.
 */
namespace Hotfix.Game.Modules;

/// <summary>Uploads nothing yet.</summary>
public sealed class PlayerSyncModule : ModuleBase
{
    public void PauseUpload() { }
    public void ResumeUpload() { }
}
