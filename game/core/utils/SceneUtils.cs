using XlsxConvert.Auto.SceneConf;

namespace Hotfix.Common.Utils;

public static class SceneUtils
{
    /// <summary>Returns how many workers an island may have; 0 for an unknown island.</summary>
    public static int GetWorkerMax(int sceneId) => GameTables.Reader.GetRecord<SceneConf_Scene_Record>("Scene", sceneId)?.Worker ?? 0;

    /// <summary>Parses a list of scene ids like "1_3_5".</summary>
    public static List<int> ParseSceneIds(string sceneRange) =>
        [
            .. sceneRange
                .Split('_', StringSplitOptions.RemoveEmptyEntries)
                .Select(part => TableNumber.Truncated(part) ?? throw new FormatException($"No scene ids: {sceneRange}")),
        ];

    /// <summary>Whether a list like "1_3_5" has the scene.</summary>
    public static bool CheckSceneIdIn(string sceneRange, int curScene)
    {
        foreach (var part in sceneRange.AsSpan().Split('_'))
            if (TableNumber.Truncated(sceneRange.AsSpan()[part]) == curScene)
                return true;
        return false;
    }
}
