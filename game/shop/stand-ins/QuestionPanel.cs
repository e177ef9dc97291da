namespace Hotfix.Game.UI.Shop;

/// <summary>A panel that closes with yes or no. It lies over the waiting panel, which its caller holds meanwhile.</summary>
public abstract class QuestionPanel : ChoicePanel
{
    public bool IsAccepted { get; private set; }

    /// <summary>Closes the panel with this answer; later answers are ignored.</summary>
    protected Task Answer(bool isAccepted) =>
        Choose(() =>
        {
            IsAccepted = isAccepted;
            return Task.FromResult(true);
        });
}
