/*
 * Builds and extends the forms that requests post; the Append methods change the form they are
 * given and return it, so calls can be nested.
 */
using Zanpari.Framework;

namespace Zanpari.Model;

/// <summary>The fields that many requests share.</summary>
public static class ParamUtils
{
    /// <summary>A form with the signed-in player's uid.</summary>
    public static HttpDictionary PackHttpParams() => AppendDefault(HttpDictionary.Create());

    /// <summary>
    /// For requests that must work without a uid, such as the notice.
    /// </summary>
    public static HttpDictionary PackHttpParamsEmpty() => HttpDictionary.Create();

    public static HttpDictionary AppendDefault(HttpDictionary param)
    {
        // Read at the time of the call, and overwrites a uid already in the form.
        param["uid"] = PassportComponent.Instance.uid;
        return param;
    }

    public static HttpDictionary AppendLangParams(HttpDictionary param)
    {
        param["lang"] = 0;
        return param;
    }

    public static HttpDictionary AppendVersionParams(HttpDictionary param)
    {
        param["client_version"] = AppConfig.app_config.version.ToString();
        param["version_sdk"] = "1.0.0";
        return param;
    }
}
