using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.Dialogs;
using Ostrel.UI;
using XlsxConvert.Auto.Unlimited;

namespace Hotfix.Game.UI.Activities;

/// <summary>One prize on a festival's track. Open it with (festival id, step, whether it is the paid one).</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivityAwardItem.prefab")]
public sealed class ActivityAwardItem : UIItem
{
    [Component("NormalContent")]
    public Animation NormalContent = null!;

    [Component("NormalContent/NormalImage")]
    public UIImage NormalImage = null!;

    [GameObject("OverContent")]
    public SceneObject OverContent = null!;

    [Component("OverContent/OverImage")]
    public UIImage OverImage = null!;

    [GameObject("LockContent")]
    public SceneObject LockContent = null!;

    [Component("LockContent/LockImage")]
    public UIImage LockImage = null!;

    [GameObject("WaitEffect")]
    public SceneObject WaitEffect = null!;

    [Component("TextNum")]
    public UIText TextNum = null!;

    [Component("ButtonReceive")]
    public UIButton ButtonReceive = null!;

    [GameObject("ButtonTipNormal")]
    public SceneObject ButtonTipNormal = null!;

    [GameObject("ButtonTipOver")]
    public SceneObject ButtonTipOver = null!;

    private ActivityObj _actObj = null!;
    private int _curIndex;
    private bool _isBottom;
    private ActivityAwardType _type;

    private Clientproto.CommActAward Step => _actObj.AwardList[_curIndex];
    private int GoodsId => _isBottom ? Step.PayAward : Step.Award;

    [ComponentEvent("ButtonReceive", ViewEventType.ButtonClick)]
    public void ClickButton() => GameEvents.Dispatch(EventIdDef.ActivityAwardReceiver, _actObj.ActivityId);

    /// <summary>Opens a dialog that says how long an endless teapot lasts.</summary>
    [ComponentEvent("ButtonTipNormal", ViewEventType.ButtonClick)]
    [ComponentEvent("ButtonTipOver", ViewEventType.ButtonClick)]
    public async Task OnButtonTipClick()
    {
        if (!GameTables.Reader.TryGetRecord<Unlimited_Unlimited_Record>("Id", GoodsId, out var row))
            return;
        var texts = new DialogContext(
            LocalizationUtils.GetLocalizedText("ID_BUTTON_SHUOMING"),
            LocalizationUtils.GetLocalizedText("ID_7000016", row.Time)
        );
        if (await CreateTopView<SimpleDialogPanel>(GetDestroyCancellationToken(), texts) is not { } dialog)
            return;
        dialog.SetRedButtonShow(false);
        dialog.SetCloseAnimation(true);
        dialog.SetOutOfTouchClosure(true);
    }

    [Event(EventIdDef.ActivityAwardFlyToBubble)]
    public void ShowEffect(IEvent e)
    {
        if (_type == ActivityAwardType.Waiting && e.TryGetContext<Vector3>(out var bubble))
            GameEvents.Dispatch(
                EventIdDef.UIMaterialAdd,
                new UIMaterialAddEventContext(NormalImage.Transform.Position, bubble, GoodsId, BubbleFromPart.Activity)
            );
    }

    protected override Task<bool> OnOpen(object? context)
    {
        (int activityId, _curIndex, _isBottom) = ((int, int, bool))context!;
        _actObj = GetModule<ActivityModule>().ActDic[activityId];
        ResetUi();
        return base.OnOpen(context);
    }

    private void ResetUi()
    {
        _type =
            (_isBottom ? _actObj.PayRecvProgresses : _actObj.RecvProgresses).ContainsKey(_curIndex) ? ActivityAwardType.Over
            : _isBottom && !_actObj.HasPay ? ActivityAwardType.Lock
            : _actObj.CurProgress >= Step.Progress ? ActivityAwardType.Waiting
            : ActivityAwardType.Normal;
        NormalImage.Sprite = OverImage.Sprite = LockImage.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(GoodsId));
        TextNum.Value = $"x{(_isBottom ? Step.PayAmount : Step.Amount)}";
        NormalContent.Object.Active = _type is ActivityAwardType.Normal or ActivityAwardType.Waiting;
        OverContent.Active = _type == ActivityAwardType.Over;
        LockContent.Active = _type == ActivityAwardType.Lock;
        WaitEffect.Active = ButtonReceive.Interactable = _type == ActivityAwardType.Waiting;

        var goodsType = GoodsUtils.GetGoodsType(GoodsId);
        bool hasTip = goodsType == GoodsTypeDef.UnlimitedPower;
        (ButtonTipOver.Active, ButtonTipNormal.Active) = (hasTip && OverContent.Active, hasTip && !OverContent.Active);
        AnimationUtils.Reset(NormalContent.Transform);
        if (_type == ActivityAwardType.Waiting)
            NormalContent.Play(
                goodsType is GoodsTypeDef.SeedsPackage or GoodsTypeDef.TreasureBox ? "HuoDongBaoXiangDH" : "HuoDongTuBiaoDH"
            );
    }
}
