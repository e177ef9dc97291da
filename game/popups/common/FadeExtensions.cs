using GameEngine;
using Ostrel.Core.Extensions;

namespace Hotfix.Game.UI.Popup;

public static class FadeExtensions
{
    private const float EndScale = .8f,
        Seconds = .14f;

    /// <summary>Shows an object, or hides it with a fade. Its template provides the entrance animation.</summary>
    public static void SetShown(this SceneObject part, bool isShown)
    {
        if (!isShown)
            part.FadeAway(part.Transform.Parent);
        part.Active = isShown;
    }

    /// <summary>Leaves a copy of the object that fades out, so the object itself can be hidden, reused or destroyed at once.</summary>
    /// <param name="parent">The parent of the copy; it must outlive the object.</param>
    /// <param name="endScale">The copy's final scale, relative to the object's.</param>
    public static void FadeAway(this SceneObject leaving, Transform? parent, float endScale = EndScale, float seconds = Seconds)
    {
        if (leaving == null || !leaving.ActiveInHierarchy || parent == null)
            return;
        var place = leaving.Transform.Position;
        var picture = leaving.Copy(parent);
        picture.Transform.DisableAllAnimations(); // otherwise the copy would replay its entrance clip
        picture.Transform.Position = place;
        picture.Transform.TweenLocalScale(picture.Transform.LocalScale * endScale, seconds);
        picture.GetOrAddComponent<CanvasGroup>().TweenAlpha(0, seconds).OnComplete(picture.Destroy);
    }
}
