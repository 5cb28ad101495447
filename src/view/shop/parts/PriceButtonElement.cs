using System.Numerics;
using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>The green button that buys something. It holds the price, and before it the currency's icon if there is one.</summary>
public sealed class PriceButtonElement : ButtonElement
{
    public PriceButtonElement()
    {
        Style = "green";
        Size = new Vector2(180, 64);
    }

    protected override string TextStyle => "price";
}
