using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Mystery;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>The level panel of Murmur Isle. Its icon shows the worn title, and a tap on it opens the title list.</summary>
public sealed class MysteryPlayerExpSubPanel : PlayerExpSubPanel
{
    [Component("Progress/Icon")]
    public UIImage ImageTitle = null!;

    private readonly TitleModule _titleModule = GetModule<TitleModule>();

    [ComponentEvent("Progress/Icon", ViewEventType.ButtonClick)]
    public Task OnBtnTitleClick() => CreateTopView<TitlePanel>(GetDestroyCancellationToken());

    [Event(EventIdDef.ViceIslandTitleChange)]
    public void OnTitleChange(IEvent e) => ShowTitle();

    protected override Task<bool> OnOpen(object? context)
    {
        ShowTitle();
        return base.OnOpen(context);
    }

    private void ShowTitle() => ImageTitle.Sprite = LoadAsset<Sprite>(_titleModule.GetWearTitleIconPath());
}
