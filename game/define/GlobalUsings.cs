global using Tomoshibi.BattleDefine;
