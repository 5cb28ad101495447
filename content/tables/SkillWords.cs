/*
 * Files the single row that gives 晕眩 its colour, #c06bff.
 */
using Zanpari.Model;

namespace Zanpari.Content;

public sealed class SkillWords : TableContent
{
    public override IEnumerable<object> Rows() => [new SkillFieldColorConfig { 晕眩 = "#c06bff" }];
}
