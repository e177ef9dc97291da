namespace Hotfix.Engine.Views;

/// <summary>The music of a layer.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class BackgroundMusicAttribute(MusicIdDef cfgId = MusicIdDef.None) : Attribute
{
    public MusicIdDef GetCfgId() => cfgId;
}
