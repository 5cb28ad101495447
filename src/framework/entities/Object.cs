using System.ComponentModel;

namespace Zanpari.Framework;

/// <summary>The base of everything that the framework pools and disposes.</summary>
public abstract class Object : IDisposable, ISupportInitialize
{
    public virtual void BeginInit() { }
    public virtual void EndInit() { }
    public virtual void Dispose() { }
}
