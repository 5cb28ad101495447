namespace Zanpari.Framework;

/// <summary>Finds windows and templates. Without further word only those that are shown.</summary>
public static partial class UIComponentSystem
{
    /// <summary>The window or template class of this name, shown or not; null if there is none.</summary>
    public static Type? FindClass(this UIComponent self, string name) => self.uibase_cname_2_type.GetValueOrDefault(name);

    public static Entity? GetOne(this UIComponent self, Type type)
    {
        if (self.uibases.TryGetDic(type.Name, out var windows))
            foreach (var window in windows.Values)
                if (window.is_active) return window.GetComponent(type);
        return null;
    }

    public static Entity? GetOne(this UIComponent self, string name) => self.GetOne(self.uibase_cname_2_type[name]);
    public static T? GetOne<T>(this UIComponent self) where T : Entity => (T?)self.GetOne(typeof(T));

    /// <summary>
    /// A page and the windows over it are still seen while the next page loads, but what they would open now would end up over that one,
    /// and pages change one at a time. A question that has come since may need its answer.
    /// </summary>
    public static bool TakesTaps(this UIComponent self, UIBase window) => window.is_active && !(self.excuting
        && (self.leaving == window || (window.ui_config?.property.ui_layer == UILayer.Window && window.made_at < self.changes)));

    /// <summary>Until the present change of pages ends, no other can begin.</summary>
    public static bool IsChangingPages(this UIComponent self) => self.excuting;

    public static bool IsOpening(this UIComponent self, Type type) => self.GetOne(type) != null;
    public static bool IsOpening(this UIComponent self, string name) => self.GetOne(name) != null;
    public static bool IsOpening<T>(this UIComponent self) where T : Entity => self.GetOne<T>() != null;

    public static void GetAll(this UIComponent self, ListComponent<UIBase> result)
    {
        foreach (var windows in self.uibases.Values)
            foreach (var window in windows.Values)
                if (window.is_active) result.Add(window);
    }

    public static void GetAll(this UIComponent self, Type type, ListComponent<Entity> result)
    {
        if (!self.uibases.TryGetDic(type.Name, out var windows)) return;
        foreach (var window in windows.Values)
            if (window.is_active) result.Add(window.GetComponent(type));
    }

    /// <summary>All of a layer, hidden ones too.</summary>
    public static void GetAll(this UIComponent self, UILayer layer, ListComponent<UIBase> result)
    {
        foreach (var windows in self.uibases.Values)
            foreach (var window in windows.Values)
                if (window.ui_config?.property.ui_layer == layer) result.Add(window);
    }

    public static void GetAll<T>(this UIComponent self, ListComponent<T> result, bool only_active) where T : Entity
    {
        if (!self.uibases.TryGetDic(typeof(T).Name, out var windows)) return;
        foreach (var window in windows.Values)
            if (window.is_active || !only_active) result.Add(window.GetComponent<T>());
    }
}
