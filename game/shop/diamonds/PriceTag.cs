using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>
/// The price on a button, in diamonds or gold. The coin festival may begin or end while the button is shown, so ask <see cref="Covers"/>
/// before anything is taken: nobody pays a price that he has not seen.
/// </summary>
public sealed class PriceTag(UIText number, UIImage icon, Func<string, Sprite?> load)
{
    private TimePrice _shown;

    public void Show(TimePrice price)
    {
        _shown = price;
        number.Value = $"{price.Count}";
        icon.Sprite = load(price.IconPath);
    }

    /// <summary>Whether the player has seen this price or a higher one. If not, the tag shows it now.</summary>
    public bool Covers(TimePrice price)
    {
        if (price.Type == _shown.Type && price.Count <= _shown.Count)
            return true;
        Show(price);
        return false;
    }
}
