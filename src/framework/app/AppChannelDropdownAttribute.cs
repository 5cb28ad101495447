using System.Reflection;
using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Editors offer the known channels for the field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AppChannelDropdownAttribute : Attribute;
