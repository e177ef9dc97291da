using System.Numerics;

namespace Hotfix.Game.UI.Activities;

/// <summary>The button of a festival. Not built yet.</summary>
public sealed class ActivityContent : UIItem
{
    public Vector3 GetPosition() => Transform.Position;
}
