namespace Zanpari.Model;

/// <summary>A moment that comes again and again, as servers write it. No table has one yet.</summary>
public sealed class CrontabTime
{
    public int hour;
    public int min;
    public int day_of_month;
    public int month;
    public int day_of_week;
    public int count;
}
