using System.Globalization;

namespace Hotfix.Common.Utils;

public static class SceneUtils
{
    /// <summary>Whether a list like "1_3_5" has the scene.</summary>
    public static bool CheckSceneIdIn(string sceneRange, int curScene)
    {
        foreach (var part in sceneRange.AsSpan().Split('_'))
            if (
                double.TryParse(sceneRange.AsSpan()[part], NumberStyles.Float, CultureInfo.InvariantCulture, out double scene)
                && (int)scene == curScene
            )
                return true;
        return false;
    }
}
