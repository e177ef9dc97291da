namespace GameEngine;

public readonly record struct TemplateAttribute(string Key, string Value);
