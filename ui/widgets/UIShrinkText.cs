namespace Ostrel.UI;

/// <summary>A single-line text that shrinks its font instead of wrapping.</summary>
public class UIShrinkText : UIText
{
    protected override void OnFieldsSet()
    {
        base.OnFieldsSet();
        Wrap = false;
    }
}
