namespace Zanpari.Model;

/// <summary>Gives a hero with an ultimate its mana, once a second.</summary>
public sealed class UnitMpRestore : LSEntity
{
    internal int frame = GameConst.FixUpdate;
}

public sealed class UnitMpRestoreLSUpdateSystem : LSUpdateSystem<UnitMpRestore>
{
    protected override void Update(UnitMpRestore self)
    {
        if (--self.frame > 0) return;
        self.frame = GameConst.FixUpdate;
        var numeric = self.GetParent<Unit>().numeric;
        numeric.Add(NumericType.MpBase, numeric[NumericType.MpRestore], true);
    }
}
