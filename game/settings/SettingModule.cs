namespace Hotfix.Game.Modules.Setting;

/// <summary>Has nothing to set yet.</summary>
public sealed class SettingModule : ModuleBase
{
    /// <summary>Whether collecting something that could still be merged asks first.</summary>
    public bool IsGoodsCollectOn() => true;
}
