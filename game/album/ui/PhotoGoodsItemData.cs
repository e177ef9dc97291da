using GameEngine;

namespace Hotfix.Game.UI.Album;

/// <summary>The open context of a photo: one goods and its index in a chain or list.</summary>
/// <param name="IsHasQuestion">It is shown as a question mark.</param>
/// <param name="Type">In the album, the tab's type; in the chain window, the goods type of the pressed item.</param>
/// <param name="IsCharacter">It belongs to an islander's keepsakes.</param>
public readonly record struct PhotoGoodsItemData(
    int GoodsId,
    int Index,
    int Award = 0,
    bool IsHasQuestion = false,
    RectTransform? Root = null,
    int Type = 0,
    bool IsLast = false,
    bool IsSelect = false,
    bool IsCharacter = false
);
