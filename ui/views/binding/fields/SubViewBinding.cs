/*
 * Fills view fields with subviews, activating them on the transforms found, one after another in a
 * range.
 */
using GameEngine;

namespace Hotfix.Engine.Views;

public sealed class SubViewBinding : FieldBinding
{
    protected override string RangeErrorName => "SubView";

    protected override async ValueTask<object?> GetValue(View view, Type type, Transform found) =>
        await view.ActivateSubViewByTransform(type, found);
}
