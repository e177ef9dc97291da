/*
 * Fills view fields with the scene objects of the transforms found.
 */
using GameEngine;

namespace Hotfix.Engine.Views;

public sealed class GameObjectBinding : FieldBinding
{
    protected override ValueTask<object?> GetValue(View view, Type type, Transform found) => new(found.Object);
}
