namespace Hotfix.Engine.Views;

/// <summary>Thrown when a template lacks an object or a widget that its view binds.</summary>
public sealed class BindingException(string message) : Exception(message);
