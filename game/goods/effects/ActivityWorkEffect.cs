namespace Hotfix.Game.Objects.Goods;

/// <summary>The axe that works by itself on festival islands.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EFF_KanFaTeXiao.prefab")]
public sealed class ActivityWorkEffect : GameObjectView
{
    /// <summary>Restarts the effect.</summary>
    public void Start()
    {
        SetActive(false);
        SetActive(true);
    }

    public void Stop() => SetActive(false);
}
