namespace Ostrel.UI;

/// <summary>A text on one line that gets smaller instead of breaking.</summary>
public class UIShrinkText : UIText
{
    protected override void OnFieldsSet()
    {
        base.OnFieldsSet();
        Wrap = false;
    }
}
