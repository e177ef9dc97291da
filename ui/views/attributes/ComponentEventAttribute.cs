namespace Hotfix.Engine.Views;

/// <summary>
/// Calls the method on an event of the widget at the path. With a range, the first argument is the widget's position in the range, counted
/// from 0. The method may return a task, whose failure is logged.
/// </summary>
/// <param name="audioCfgId">The click sound. Range bindings play none.</param>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class ComponentEventAttribute(
    string path,
    ViewEventType eventType,
    uint rangeMin = 0,
    uint rangeMax = 0,
    bool absolute = false,
    SoundIdDef audioCfgId = SoundIdDef.UIClick
) : BindingAttribute(path, rangeMin, rangeMax, ComponentType.Undefined, absolute)
{
    public ViewEventType GetEventType() => eventType;

    public SoundIdDef GetAudioCfgId() => audioCfgId;
}
