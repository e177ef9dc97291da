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

    /// <summary>Scenes 1 to 3 are permanent; all later ones belong to festivals.</summary>
    public static bool IsActivityScene(int sceneId) => sceneId >= ActivitySceneIdMin;
}
