using GameEngine;
using Ostrel.Core.Extensions;

namespace Hotfix.Game.UI.Popup;

public static class Farewell
{
    private const float EndScale = .8f,
        Seconds = .14f;

    /// <summary>For a part that comes and goes. How it comes, its template says.</summary>
    public static void SetShown(this SceneObject part, bool isShown)
    {
        if (!isShown)
            part.FadeAway(part.Transform.Parent);
        part.Active = isShown;
    }

    /// <summary>
    /// Leaves a picture behind that fades, so that nothing is gone from one frame to the next. The object itself can be hidden, used elsewhere or
    /// ended at once.
    /// </summary>
    /// <param name="home">Where the picture lies; it must outlive the object.</param>
    /// <param name="endScale">Below 1 it shrinks on the way.</param>
    public static void FadeAway(this SceneObject leaving, Transform? home, float endScale = EndScale, float seconds = Seconds)
    {
        if (leaving == null || !leaving.ActiveInHierarchy || home == null)
            return;
        var place = leaving.Transform.Position;
        var picture = leaving.Copy(home);
        picture.Transform.DisableAllAnimations(); // or what plays when shown would begin again
        picture.Transform.Position = place;
        picture.Transform.TweenLocalScale(picture.Transform.LocalScale * endScale, seconds);
        picture.GetOrAddComponent<CanvasGroup>().TweenAlpha(0, seconds).OnComplete(picture.Destroy);
    }
}
