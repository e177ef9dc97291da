namespace Hotfix.Game.UI.Popup;

/// <summary>One round of work at a tree or a rock: the seconds that it takes and the energy that it costs.</summary>
public sealed record ObResourcesContext(int Time, int Consume, GoodsTypeDef GoodsType);
