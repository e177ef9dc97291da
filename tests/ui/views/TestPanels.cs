using Hotfix.Engine.Views;

namespace Tests.UI.Views;

/// <summary>The base of the tests' nearly empty panels.</summary>
[Asset("Assets/Bundles/UI/UICommon/ItemIcon/Prefabs/Views/SimpleIcon.prefab")]
public abstract class TestPanel : UIPanel;

[UIView(UILevel.Window)]
public sealed class WindowPanel : TestPanel;

[UIView(UILevel.Window, fullScreen: true)]
public sealed class FullPanel : TestPanel;

[UIView(UILevel.Dialog)]
public sealed class DialogPanel : TestPanel;

[UIView(UILevel.Notification)]
public sealed class NoticePanel : TestPanel;

[Asset("Assets/Bundles/UI/UICommon/ItemIcon/Prefabs/Views/SimpleIcon.prefab")]
[UIView(UILevel.Layer, fullScreen: true)]
public sealed class TestLayer : UILayer;

[Asset("Assets/Bundles/UI/UICommon/ItemIcon/Prefabs/Views/SimpleIcon.prefab")]
[UIView(UILevel.Layer, keepAlive: true)]
public sealed class LastingLayer : UILayer;
