using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Common.Windows;

/// <summary>
/// A window's copy of a home screen counter, placed exactly over the original, which the window's veil dims. Purchases thus fly to a bright
/// counter on every island.
/// </summary>
[Asset("Assets/Bundles/UI/UICommon/Coins/Prefabs/CoinAddCommon.prefab")]
public sealed class CounterCover : CoinCommon
{
    /// <summary>Hidden, unless the window gives it a use.</summary>
    [GameObject("Progress/Add")]
    public SceneObject ButtonAdd = null!;

    protected override int GetBindingDepth() => 2;

    protected override Task<bool> OnOpen(object? context)
    {
        ButtonAdd.Active = false;
        var home = HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Layer)!;
        if (Find(home, $"Resources{context}") is { } counter)
        {
            GameLoop.Current.Layout.LayOut((RectTransform)Transform.Parent!);
            Icon.Sprite = counter.Object.Find("Progress/Icon")!.GetComponent<UIImage>()!.Sprite;
            Transform.Position += counter.Object.Find("Progress")!.Transform.Position - Progress.Transform.Position;
        }
        return base.OnOpen(context);
    }

    private static Transform? Find(Transform parent, string name)
    {
        for (int i = 0; i < parent.ChildCount; i++)
            if (parent.GetChild(i) is { Object.Active: true } child && (child.Object.Name == name ? child : Find(child, name)) is { } found)
                return found;
        return null;
    }
}
