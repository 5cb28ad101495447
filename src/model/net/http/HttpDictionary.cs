using System.Globalization;
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The form fields of one request, sent in the order in which they were first set. Pooled: who creates it disposes it.</summary>
public sealed class HttpDictionary : Framework.Object
{
    private readonly OrderedDictionary<string, object?> _dic = [];
    private bool _is_dispose;

    public IReadOnlyDictionary<string, object?> dic => Open();

    public object? this[string key]
    {
        get => Open()[key];
        set => Open()[key] = value;
    }

    public static HttpDictionary Create(IEnumerable<KeyValuePair<string, object?>>? pairs = null)
    {
        var form = ObjectPool.Instance.Fetch<HttpDictionary>();
        form._is_dispose = false;
        foreach (var (key, value) in pairs ?? []) form[key] = value;
        return form;
    }

    public void Clear() => _dic.Clear();

    public override void Dispose()
    {
        if (_is_dispose) return;
        Clear();
        _is_dispose = true;
        ObjectPool.Instance.Recycle(this);
    }

    /// <summary>The fields as text: switches as "True" and "False", enumerations by name, what is absent as nothing.</summary>
    internal IEnumerable<KeyValuePair<string, string>> ToForm()
    {
        foreach (var (key, value) in Open())
            yield return new KeyValuePair<string, string>(key, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
    }

    private OrderedDictionary<string, object?> Open()
    {
        ObjectDisposedException.ThrowIf(_is_dispose, this);
        return _dic;
    }
}
