using System.Numerics;
using GameEngine;
using Hotfix.Game.Guide;
using Ostrel.UI;

namespace Hotfix.Game.UI.Guide;

/// <summary>A dimming mask over the board with a hole in it. Only the hole lets touches through.</summary>
public abstract class GuideHolePanel : GuidePanel
{
    /// <summary>The picture with the hole.</summary>
    [Component("ImageMask/Image")]
    public UIImage Image = null!;

    [Component("ImageMask")]
    public Transform ImageMask = null!;

    [Component("Board/GoodsLayer", absolute: true)]
    public Transform GoodsLayer = null!;

    /// <summary>Shows the step's hole over its cell.</summary>
    protected void ShowHole()
    {
        ShowPicture(Image, GuideStepRecord.HollowPicture);
        CalcPicturePosition();
        Transform.SetAsLastSibling();
    }

    protected void ShowPicture(UIImage image, string fileName)
    {
        image.Sprite = LoadPicture(fileName);
        image.TakeSizeOfSprite();
    }

    /// <summary>Parses "x_y". Null when the text is not two whole numbers; parts that are not numbers are also logged.</summary>
    protected Cell? ReadCell(string text)
    {
        if (text.Split('_').Length != 2)
            return null;
        var cell = GuideUtils.ParseCell(text);
        if (cell == null)
            Logger.Error(LogTagDef.Config, "镂空起点配置错误,字符无法转化成为数字{0},{1}", text, this);
        return cell;
    }

    private void CalcPicturePosition()
    {
        if (ReadCell(GuideStepRecord.StartingPoint) is not { } cell)
            return;
        var lowering = new Vector2(0, GuideStepRecord.OffsetGridNumber / 10f * 2 * TileDef.HalfTile.Y);
        Image.Transform.LocalPosition = GuideBoard.ToOverlay(TilesUtils.GetTileOrigin(cell) - lowering, GoodsLayer, ImageMask);
    }
}
