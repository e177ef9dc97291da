namespace Hotfix.Common.Constant;

public static class SceneDef
{
    public const int NoneSceneId = 0;
    public const int MainSceneId = 1;
    public const int MysterySceneId = 2;
    public const int ParadiseBaySceneId = 3;
    public const int ActivitySceneIdMin = 4;
    public const int PirateIslandId = 4;
    public const int MythicalIsland = 5;

    /// <summary>Festival islands come and go; the first three stay.</summary>
    public static bool IsActivityScene(int sceneId) => sceneId >= ActivitySceneIdMin;
}
