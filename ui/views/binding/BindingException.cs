namespace Hotfix.Engine.Views;

/// <summary>A view and its template do not fit together.</summary>
public sealed class BindingException(string message) : Exception(message);
