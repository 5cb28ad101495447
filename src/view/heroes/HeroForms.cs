using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Some heroes evolve in battle. The player owns, raises and dresses only the base form.</summary>
public static class HeroForms
{
    public static HeroConfig BaseForm(this HeroConfig form) => HeroConfigCategory.Instance.Get(form.parent) ?? form;

    /// <summary>The base form of an evolved one, and the reverse. Most heroes have none.</summary>
    public static HeroConfig? OtherForm(this HeroConfig form) =>
        HeroConfigCategory.Instance.Get(form.parent > 0 ? form.parent : HeroConfigCategory.Instance.GetChild(form.id));
}
