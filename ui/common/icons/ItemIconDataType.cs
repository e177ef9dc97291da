namespace Hotfix.Game.UI.Common.ItemIcon;

/// <summary>Where an icon takes its picture from.</summary>
public enum ItemIconDataType
{
    Simple = 0,
    FromEntity = 1,
    FromConfig = 2,
    FromResource = 3,
}
