/*
 * Shows the engine and assets versions while the game starts, then plays its fade-out and hides;
 * OnCreate must have found the two texts before SetVersion writes to them.
 */
using GameEngine;
using Ostrel.Core.Behaviours;

namespace Game.Hotfix;

/// <summary>The loading screen that is shown while the game starts.</summary>
public sealed class HotfixWindow : SinglePanel<HotfixWindow>
{
    private Text _engineVersion = null!,
        _assetsVersion = null!;

    protected override string PrefabPath => "Assets/Bundles/Hotfix/Prefabs/HotfixWindow.prefab";

    public void SetVersion(string engineVersion, string assetsVersion)
    {
        // The localized text is a format pattern whose {0} takes the version.
        _engineVersion.Value = string.Format(Hotfix.Localize.GetText("ID_ENGINE_VERSION"), engineVersion);
        _assetsVersion.Value = string.Format(Hotfix.Localize.GetText("ID_ASSETS_VERSION"), assetsVersion);
    }

    public async Task FadeOutAndClose()
    {
        var animations = Root.GetComponent<AnimationList>()!;
        animations.Play("FadeOut");
        // Play does not wait, so the length of the animation is waited for here; a missing one
        // counts as 0 seconds.
        await Wait.Seconds(animations.GetAnimation("FadeOut")?.Length ?? 0, animations.DestroyToken);
        Close();
    }

    protected override void OnCreate()
    {
        _engineVersion = Find<Text>("SafeArea/PanelVersions/EngineVersion");
        _assetsVersion = Find<Text>("SafeArea/PanelVersions/AssetsVersion");
    }
}
