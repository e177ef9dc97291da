namespace Hotfix.Engine.Views;

/// <summary>The open and close sounds of a view, with their delays in seconds.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SoundAttribute(
    SoundIdDef soundOnOpenCfgId,
    SoundIdDef soundOnCloseCfgId,
    float soundOnOpenDelay = 0,
    float soundOnCloseDelay = 0
) : Attribute
{
    public SoundIdDef GetSoundOnOpenCfgId() => soundOnOpenCfgId;

    public SoundIdDef GetSoundOnCloseCfgId() => soundOnCloseCfgId;

    public float GetSoundOnOpenDelay() => soundOnOpenDelay;

    public float GetSoundOnCloseDelay() => soundOnCloseDelay;
}
