using GameEngine;
using Hotfix.Game.Behaviours;

namespace Hotfix.Game.UI.Activities;

/// <summary>Gift packs side by side, a page and a dot for each. It does not open without a page.</summary>
public abstract class PagedGiftWindow : ChoicePanel
{
    [Component("/")]
    public Animation Ani = null!;

    [Component("ScrollSnap")]
    public ScrollSnap ScrollSnap = null!;

    /// <summary>Receives the taps beside the pages.</summary>
    [Component("ScrollSnap")]
    public PointerEventDispatcher EventDispatcher = null!;

    [Component("ScrollSnap/Viewport/Content")]
    public Transform Content = null!;

    [Component("ToggleGroup")]
    public ToggleGroup ToggleGroup = null!;

    [GameObject("ButtonPrevious")]
    public SceneObject ButtonPrevious = null!;

    [GameObject("ButtonNext")]
    public SceneObject ButtonNext = null!;

    /// <summary>The pages and their dots.</summary>
    private readonly List<UIItem> _pagesAndDots = [];

    public static string GetInterface(int layout) => $"{PathDef.TimeLimitGiftPrefabDir}GiftPage{layout}.prefab";

    [ComponentEvent("ButtonClose", ViewEventType.ButtonClick)]
    public Task CloseSelf() => ClosePanel();

    [ComponentEvent("ButtonPrevious", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UIPageChange)]
    public void OnPreviousClick() => ScrollSnap.Previous();

    [ComponentEvent("ButtonNext", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UIPageChange)]
    public void OnNextClick() => ScrollSnap.Next();

    /// <summary>Calls <see cref="AddPage"/> for each pack.</summary>
    protected abstract Task InitPages(object? context);

    protected override int GetBindingDepth() => 2;

    protected override async Task<bool> OnOpen(object? context)
    {
        EventDispatcher.OnPointerClickEvent.Add(OnPointerClick);
        ScrollSnap.Centred.Add(OnPanelCentered);
        await InitPages(context);
        if (ScrollSnap.PageCount == 0)
            return false;
        ScrollSnap.Dots = ToggleGroup;
        ToggleGroup.Object.Active = ScrollSnap.PageCount > 1;
        UpdateNavigator();
        return await base.OnOpen(context);
    }

    protected override Task PlayClose() => Ani.PlayUntilFinished("WuZiLiBaoOff", GetDestroyCancellationToken());

    protected override bool OnClose()
    {
        ClosePages();
        EventDispatcher.RemoveAllListeners();
        ScrollSnap.Centred.Clear();
        return base.OnClose();
    }

    protected async Task AddPage<TPage>(object gift, int layout, bool isFocused = false)
        where TPage : GiftPage
    {
        if (
            await CreateSubView<GiftToggle>(ToggleGroup.Transform) is not { } dot
            || await CreateSubView<TPage>(Content, GetInterface(layout), context: gift) is not { } page
        )
            return;
        dot.SetGroup(ToggleGroup);
        ScrollSnap.AddPage(page.GetRootTransform()!, ScrollSnap.PageCount, isFocused);
        _pagesAndDots.AddRange([page, dot]);
    }

    private void OnPointerClick(PointerEvent e)
    {
        Logger.Info(LogTagDef.View, "OnPointerClick");
        CloseSelf().Forget();
    }

    private void ClosePages()
    {
        _pagesAndDots.ForEach(part => part.Recycle());
        _pagesAndDots.Clear();
    }

    private void OnPanelCentered(int centred, int selected) => UpdateNavigator();

    private void UpdateNavigator()
    {
        ButtonPrevious.Active = ScrollSnap.CurrentPage > 0;
        ButtonNext.Active = ScrollSnap.CurrentPage < ScrollSnap.PageCount - 1;
    }
}
