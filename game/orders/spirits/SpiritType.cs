namespace Hotfix.Game.Modules;

public enum SpiritType
{
    Normal = 1,

    /// <summary>Offers a choice of goods for a video.</summary>
    Ad = 2,
}
