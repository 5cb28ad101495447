namespace Zanpari.Engine;

/// <summary>A sound or a tune of the content, as its file holds it.</summary>
public sealed record AudioClip(string Name, byte[] File);
