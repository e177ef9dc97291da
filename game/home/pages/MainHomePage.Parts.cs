/*
 * Binds three panels of the page and combines them with its other panels into the arrays the base
 * class reads. The arrays are expression-bodied, so a new one is built on each read from what the
 * bound fields hold then.
 */
using GameEngine;

namespace Hotfix.Game.UI.Home;

// The parts that only this page has, and which stories and lessons hide.
public sealed partial class MainHomePage
{
    [GameObject("PanelBG/ImageGoodsTaskContent")]
    public SceneObject ImageGoodsTaskContent = null!;

    [GameObject("PanelBG/PanelGift")]
    public SceneObject PanelGift = null!;

    [GameObject("PanelBG/PanelTask")]
    public SceneObject PanelTask = null!;

    protected override SceneObject[] LeftParts => [ImageGoodsTaskContent, PanelTask, PanelActivityObj.Object];
    protected override SceneObject[] RightParts => [PanelGift, PanelRightBottom];
    protected override SceneObject[] TopOfLessons => [PanelTop, ImageGoodsTaskContent, PanelActivityObj.Object];
    protected override SceneObject[] SidesOfLessons => [PanelTask, PanelRightBottom, PanelGift];
}
