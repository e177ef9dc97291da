/*
 * Replaces the listeners of a button's click with a view method and, outside a range, an optional
 * sound.
 */
using System.Reflection;
using Ostrel.UI;

namespace Hotfix.Engine.Views;

public sealed class UIButtonEventBinding : EventBinding<UIButton>
{
    protected override void Bind(UIButton button, View view, MethodInfo method, ComponentEventAttribute attribute, int? index)
    {
        button.Clicked.Clear();
        if (index is { } i)
        {
            var call = Connect<int>(view, method);
            button.Clicked.Add(() => call(i));
            return;
        }
        // The sound is a separate listener, so the method needs no code for it.
        if (attribute.GetAudioCfgId() > SoundIdDef.None)
            button.Clicked.Add(() => view.PlaySoundById(attribute.GetAudioCfgId()));
        button.Clicked.Add(Connect(view, method));
    }
}
