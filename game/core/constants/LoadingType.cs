namespace Hotfix.Common.Constant;

/// <summary>The stages of the loading bar, in percent.</summary>
public enum LoadingType
{
    None = 0,
    Prefab = 25,
    Effects = 50,
    Goods = 80,
    Fog = 90,
    Finish = 100,
}
