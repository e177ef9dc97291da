namespace Hotfix.Game.Sdk;

/// <param name="Code">One of <see cref="AntiAddictionErrorCode"/>.</param>
public readonly record struct AntiAddictionStartupResult(int Code);
