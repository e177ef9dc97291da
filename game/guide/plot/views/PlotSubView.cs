namespace Hotfix.Game.UI.Plot;

/// <summary>A part of the story's panel.</summary>
public abstract class PlotSubView : UIItem
{
    /// <summary>Stops all movement and shows nothing, as before the story.</summary>
    public abstract void Reset();

    /// <summary>Hurries what moves at the moment.</summary>
    public abstract void Forward();

    protected override bool OnClose()
    {
        Reset();
        return base.OnClose();
    }
}
