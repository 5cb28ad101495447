using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>The base of the game's windows and templates.</summary>
public abstract class ATutorialLifeCycle<T> : AUIBaseLifeCycle<T> where T : Entity;

/// <summary>The same for those that open with a parameter of their own type.</summary>
public abstract class ATutorialLifeCycle<T, P> : AUIBaseLifeCycle<T, P> where T : Entity where P : IUIParam?;
