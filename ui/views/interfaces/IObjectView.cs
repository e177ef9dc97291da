/*
 * Extends a view with its asset attribute, which may be null, and with control of visibility,
 * scale and position.
 */
using System.Numerics;

namespace Hotfix.Engine.Views;

public interface IObjectView : IView
{
    AssetAttribute? GetAssetAttribute();
    bool IsVisible();
    void SetVisible(bool visible);
    void SetActive(bool active);
    void SetScale(Vector3 scale);
    void SetPosition(Vector3 position);
    void SetLocalPosition(Vector3 position);
}
