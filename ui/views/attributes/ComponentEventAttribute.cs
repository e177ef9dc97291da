namespace Hotfix.Engine.Views;

/// <summary>
/// Calls a method when something happens to the widget at the path. With a range the method gets first which one it was, counted from 0.
/// It may return a task, whose failure is logged.
/// </summary>
/// <param name="audioCfgId">Heard at a click, unless there is a range.</param>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class ComponentEventAttribute(
    string path,
    ViewEventType eventType,
    uint rangeMin = 0,
    uint rangeMax = 0,
    bool absolute = false,
    SoundIdDef audioCfgId = SoundIdDef.UIClick
) : BindingAttribute(path, rangeMin, rangeMax, absolute)
{
    public ViewEventType GetEventType() => eventType;

    public SoundIdDef GetAudioCfgId() => audioCfgId;
}
