using Zanpari.Engine;

namespace Zanpari.Framework;

/// <summary>Nothing but the packages themselves brings files to the device.</summary>
public sealed class DefaultDeliveryQueryServices : IDeliveryQuery
{
    public bool QueryDeliveryFiles(string packageName, string fileName) => false;
    public StoredFile GetDeliveryFileInfo(string packageName, string fileName) => throw new NotImplementedException();
}
