using System.Numerics;

namespace Hotfix.Game.UI.Popup;

/// <summary>What a <see cref="TipPopup"/> says, and where.</summary>
/// <param name="IsLeftArrow">The bubble stands to the right of the point.</param>
public sealed record TipContext(TextProperty Title, Vector3 WorldPosition, List<TextProperty>? Contents, bool IsLeftArrow);
