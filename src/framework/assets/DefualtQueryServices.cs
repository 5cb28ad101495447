/*
 * Answers from the name list cached by StreamingAssetsHelper, whatever the package name.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

public sealed class DefualtQueryServices : IBuiltInQuery
{
    public bool QueryStreamingAssets(string packageName, string fileName) => StreamingAssetsHelper.FileExists(packageName, fileName);
}
