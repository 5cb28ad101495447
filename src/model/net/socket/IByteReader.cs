namespace Zanpari.Model;

/// <summary>The reading side of a packet, for code that must not change it.</summary>
public interface IByteReader
{
    bool readBool();
    sbyte readInt8();
    short readInt16();
    int readInt32();
    long readInt64();
    float readFloat32();
    double readFloat64();
    string readString();

    /// <summary>A length of 0 reads all that remain.</summary>
    byte[] readBytes(int length = 0);

    int getReadOffset();
    int getDataSize();
}
