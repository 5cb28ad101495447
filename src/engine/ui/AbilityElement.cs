namespace Zanpari.Engine;

/// <summary>Gives another ability to the control that it is in, instead of being a control of its own.</summary>
public abstract class AbilityElement : Element;
