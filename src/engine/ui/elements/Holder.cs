namespace Zanpari.Engine;

/// <summary>Stands for its node where a component is asked for.</summary>
public sealed class Holder : Component;
