using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Castle;
using Hotfix.Game.UI.Popup;
using Ostrel.Core.Utils;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// The foundation of a castle, with the pieces placed on it. A tap opens the help or, with all four pieces, the build popup. A refresh with
/// the context true, which follows the landing of a piece, opens the build popup of a full foundation without a tap.
/// </summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsCastleFoundation.prefab")]
public sealed class CastleFoundationGoods : GoodsView
{
    private const float ArrowSeconds = 4;

    private static readonly Vector3 _decorationPlace = new(-2.77f, -.5f, 0);

    private readonly HeadPopup<CastleFoundationQuestionPopup> _question;
    private readonly HeadPopup<BuildPopup> _buildPopup;
    private readonly HeadPopup<CastleArrowPopup> _castleArrow;
    private FoundationDecorationView? _foundationDecorationView;

    /// <summary>Whether a piece for this foundation lay on the board at the last update.</summary>
    private bool _hasPiece;

    public CastleFoundationGoods()
    {
        _question = AddPopup<CastleFoundationQuestionPopup>(GoodsDef.FourTileCenterOffset - new Vector2(0, 50));
        _buildPopup = AddPopup<BuildPopup>(GoodsDef.FourTilePopupOffset, isHigh: true);
        _castleArrow = AddPopup<CastleArrowPopup>(GoodsDef.PopupOffset + new Vector2(130, 100));
    }

    private int Placed => Entity.GetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber);

    public bool IsCanBuilding() => Placed >= GoodsModule.FoundationPlaces;

    public async Task ShowGuideTipsArrow()
    {
        await _castleArrow.Show();
        AttachTimer(ArrowSeconds, _castleArrow.Hide);
    }

    /// <summary>The first piece may have come onto the board, by a merge or out of a bubble.</summary>
    [Event(EventIdDef.GoodsViewAdd)]
    public Task OnGoodsViewAdd(IEvent e) => _hasPiece == Board.SceneContainerCastleFormula(Entity) ? Task.CompletedTask : UpdateView();

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        await OpenFoundationDecoration();
        return true;
    }

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        await base.OnRefresh(context);
        if (context is true && IsCanBuilding())
            await OpenBuildPopup();
        return true;
    }

    protected override bool OnClose()
    {
        _foundationDecorationView?.Recycle();
        return base.OnClose();
    }

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (Entity.State == GoodsState.Unactivated)
            return;
        _castleArrow.Hide();
        if (IsCanBuilding())
            await OpenBuildPopup();
        else
            await OpenHelpDialog();
    }

    protected override async Task UpdateView()
    {
        if (IsDisappearing)
            return;
        _hasPiece = Board.SceneContainerCastleFormula(Entity);
        _foundationDecorationView?.UpdateView();
        await OpenHelpMarkPopup();
        await UpdateCastleFoundationView();
    }

    /// <summary>The foundation is pale until a piece is placed on it or lies on the board.</summary>
    private async Task UpdateCastleFoundationView()
    {
        if (GoodsContent is not { } content)
            return;
        bool isBegun = (Placed > 0 || _hasPiece) && Entity.Interactive();
        string picture = Entity.GetStringProperty(isBegun ? GoodsPropertyType.MatureResource : GoodsPropertyType.Resource);
        content.SetMaterial(isBegun ? GoodsMaterialType.Normal : GoodsMaterialType.NotBuilt);
        await content.UpdateIcon(PathUtils.Combine(PathDef.ObjectsDir, picture));
    }

    private Task StartBuildingCastle()
    {
        Board.StartBuildingCastle(Entity);
        return Task.CompletedTask;
    }

    private async Task OpenFoundationDecoration()
    {
        _foundationDecorationView = await CreateSubView<FoundationDecorationView>(GoodsContent?.Transform ?? Transform, Entity);
        _foundationDecorationView?.SetLocalPosition(_decorationPlace);
    }

    private Task OpenHelpMarkPopup() => _question.ShowIf(Entity.Interactive());

    private Task OpenHelpDialog() => CreateTopView<CastleHelpDialog>(GetDestroyCancellationToken(), Entity);

    private Task OpenBuildPopup() =>
        _buildPopup.Show(popup =>
        {
            popup.SetSendClickCallBack(StartBuildingCastle);
            return popup.Refresh();
        });
}
