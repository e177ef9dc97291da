namespace Hotfix.Game.UI.Common.Permanent;

[Asset("Assets/Bundles/UI/UIView/Loading/Prefabs/LoadingPanel.prefab")]
[UIView(UILevel.Loading)]
public sealed class LoadingPanel : UIPanel
{
    public void SetIsLogin(bool isLogin) { }
}
