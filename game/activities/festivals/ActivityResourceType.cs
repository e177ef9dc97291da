namespace Hotfix.Common.Constant;

/// <summary>What the head of a festival's window shows.</summary>
public enum ActivityResourceType
{
    ImageAndText = 1,
    Image = 2,
    Text = 3,
}
