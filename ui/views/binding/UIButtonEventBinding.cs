/*
 * Connects a button's click to a view method after dropping the click's earlier listeners.
 */
using System.Reflection;
using Ostrel.UI;

namespace Hotfix.Engine.Views;

internal sealed class UIButtonEventBinding : EventBinding<UIButton>
{
    protected override void Bind(UIButton button, View view, MethodInfo method, ComponentEventAttribute mark, int? index)
    {
        button.Clicked.Clear();
        // In a range the method gets the button's position, and no sound is added.
        if (index is { } i)
        {
            var call = Connect<int>(view, method);
            button.Clicked.Add(() => call(i));
            return;
        }
        if (mark.GetAudioCfgId() > SoundIdDef.None)
            button.Clicked.Add(() => view.PlaySoundById(mark.GetAudioCfgId()));
        button.Clicked.Add(Connect(view, method));
    }
}
