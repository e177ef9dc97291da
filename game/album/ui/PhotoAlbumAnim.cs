using GameEngine;

namespace Hotfix.Game.UI.Album;

/// <summary>The wrapped present that covers a photo until its reward is claimed.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EFF_TuJianJiangLi.prefab", loadSync: true)]
public sealed class PhotoAlbumAnim : UIItem
{
    public const string WaitClip = "TuJianJiangLi1",
        OpenClip = "TuJianJiangLi2";

    [GameObject("EFF_TuJianGlow1")]
    public SceneObject RecEffect1 = null!;

    [GameObject("EFF_TuJianGlow2")]
    public SceneObject RecEffect2 = null!;

    [Component("Image1")]
    public Transform Image = null!;

    public void SetAnimActive(bool isActive) => SetActive(isActive);

    public void ChangeAnim(string name) => AnimationUtils.ResetThenPlayByName(Image, name);

    /// <summary>The first effect glows while the present waits; the second bursts when it opens.</summary>
    public void SetEffect(bool isEffect1, bool isActive) => (isEffect1 ? RecEffect1 : RecEffect2).Active = isActive;
}
